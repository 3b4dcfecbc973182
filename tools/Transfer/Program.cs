using ZUzuZi.FTP;

if (args.Length < 3)
{
    Console.WriteLine("""
        Brings folders to an FTP server and back.

          transfer d  URL PATH    download a file, or a folder with all below it
          transfer u  URL PATH    upload a file or a folder
          transfer m  URL .       make a folder
          transfer r  URL NAME    rename
          transfer f  URL NAME    say where below the folder files of that name lie
          transfer p  URL PATH    say what is missing here or has another size
          transfer ef URL .       delete a file
          transfer ed URL .       delete a folder with all below it

        Options: --id:USER --include:.txt+.csv --exclude:.bak --excludepath:FOLDER --delete:true (a local x.delete deletes x over there)
        The password comes from FTP_PASSWORD; FTP_TLS=1 encrypts, with the client certificate in the file FTP_CERTIFICATE if there is one.
        """);
    return 2;
}
return Manager.Start(args) ? 0 : 1;
